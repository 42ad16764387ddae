#include "engine/people/cNewRot.h"

#include <algorithm>

const cRotSection& cNewRot::sectionAt(float engineTime) const {
    auto later = std::upper_bound(sections.begin() + 1, sections.end(), engineTime,
                                  [](float time, const cRotSection& section) { return time < section.t; });
    return *(later - 1);
}

float cNewRot::angle(float t) const {
    return sectionAt(clock->simTime + t).angleAt(clock->simTime + t);
}

float cNewRot::angvel(float t) const {
    return sectionAt(clock->simTime + t).angvelAt(clock->simTime + t);
}

void cNewRot::addSection(float length, float ang, float vel, float acc) {
    sections.push_back({stop, ang, vel, acc});
    stop += length;
}

float cNewRot::add(const cRot& plan) {
    const float length = plan.stop > 0 ? plan.stop : 0.01f;
    for (std::size_t i = 0; i < plan.sections.size(); ++i) {
        const cRotSection& section = plan.sections[i];
        const float end = i + 1 < plan.sections.size() ? plan.sections[i + 1].t : length;
        addSection(end - section.t, section.ang, section.vel, section.acc);
    }
    flag = 1;
    return length;
}

float cNewRot::moveToTime(float ang1, float t, float dir, float acc) {
    return add(cRot::moveToTime(angle(0), ang1, angvel(0), t, dir, acc, 120));
}

float cNewRot::moveTo(float ang1, float v1, float dir, float vMax, float acc) {
    return add(cRot::moveTo(angle(0), ang1, angvel(0), v1, dir, vMax, acc));
}

void cNewRot::chopStart(float time) {
    std::size_t over = 0;
    while (over + 1 < sections.size() && sections[over + 1].t < time) ++over;
    sections.erase(sections.begin(), sections.begin() + over);
}

void cNewRot::chopEnd(float time) {
    while (sections.size() > 1 && sections.back().t > time) sections.pop_back();
    stop = std::min(stop, time);
}

bool cNewRot::syncToLiveTime(float liveTime) {
    chopEnd(liveTime);
    if (liveTime <= stop) return false;
    const cRotSection& last = sectionAt(stop);
    if (last.acc == 0)
        stop = liveTime; // it goes on alike anyway
    else
        addSection(liveTime - stop, last.angleAt(stop), last.angvelAt(stop), 0);
    return true;
}
