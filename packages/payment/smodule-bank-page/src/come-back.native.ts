/** On phones, the app itself waits behind the bank's page. */
export const comingBack: Promise<void> | undefined = undefined;
