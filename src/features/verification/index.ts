export { AccountGate, AccountState } from "./AccountGate";
