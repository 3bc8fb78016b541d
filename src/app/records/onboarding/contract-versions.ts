/** The agreements that this version of the app shows; users keep the number of the one they signed. */
export const LATEST_STAFFER_CONTRACT_VERSION = 3;
export const LATEST_CLIENT_CONTRACT_VERSION = 2;
