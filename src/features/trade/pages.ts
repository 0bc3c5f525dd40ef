export { PurchasePage } from "./purchase/PurchasePage";
