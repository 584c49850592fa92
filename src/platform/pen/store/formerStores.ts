/** A phone has one app at a time, whose `pointDisk` goes on with the store of the former version. */
export const takeOverFormerStores = async (): Promise<void> => undefined;
