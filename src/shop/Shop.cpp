#include "shop/Shop.h"

#include "career/CareerEvents.h"
#include "online/CustomerDataController.h"
#include "online/ServerRequest.h"
#include "ui/UI.h"

void Shop::PurchaseNONIapItem(const std::string& productID) {
    UI::ShowGenericLoading();
    ServerRequest::Post("BuyNonIapItems", {{"productid", productID}}, [](const ServerRequest::Json& reply) {
        if (!ServerRequest::Succeeded(reply)) return CustomerDataController::ShowNotEnoughModal(true);
        const std::string bought = reply.at("productid");
        const int price = CustomerDataController::GetInGameItems().GetBoosts(bought).CreditPrice;
        CareerEvents::LogInGamePurchaseEvent(bought, price);
        CustomerDataController::UpdateCustomerData(reply);
        UI::DrawBoostsFlying();
        UI::UpdateTopBar();
    });
}
