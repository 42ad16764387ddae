// People: every instance has a row of the `people` texture, which matchview/figures/FigureCast.h describes. Its bones come
// first, three texels each; then his colours and his face.
const int SKIN = 63, HAIR = 64, SHIRT = 65, PATTERN = 66, SHORTS = 67, SOCKS = 68, BOOTS = 69, PRINT = 70, SHAPE = 71, NOW = 74, GAZE = 75, WEARS = 76;

vec4 of(int texel, int row) { return texelFetch(people, ivec2(texel, row), 0); }

// What is worn over a shirt is darker: a tracksuit (2), a suit or a pullover
vec3 coat(vec3 shirt, float over) { return max(shirt * 0.77, vec3(over < 2.5 ? 0.17 : 0.11)); }

// The bones that a vertex follows, as the rows of one matrix
void bonesOf(int row, vec3 bones, vec3 weights, out vec4 x, out vec4 y, out vec4 z)
{
    ivec3 first = ivec3(bones + 0.5) * 3;
    x = of(first.x, row) * weights.x + of(first.y, row) * weights.y + of(first.z, row) * weights.z;
    y = of(first.x + 1, row) * weights.x + of(first.y + 1, row) * weights.y + of(first.z + 1, row) * weights.z;
    z = of(first.x + 2, row) * weights.x + of(first.y + 2, row) * weights.y + of(first.z + 2, row) * weights.z;
}
