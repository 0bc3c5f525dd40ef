export { taxIdentities } from "./forms/taxIdentities";
export { type ExternalAccount, openProvider, type Provider, receiveExternalAccounts } from "./login/externalAccounts";
export { logOut } from "./login/logOut";
