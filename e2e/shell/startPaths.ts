/** What the app asks at its start, whoever uses it. */
export const updateCheck = '/osmdb/appVersionRest/appUpgradeByAppIdMarketTypeVersion';
export const maintenance = '/osmdb/upgrade/queryUpgrade';
