// Awaits its feature: fmodule-business-lunch itself. Until then no lunches are offered.
export const BusinessLunchEntrypoint = (_props: {readonly instanceID: string}): null => null;
