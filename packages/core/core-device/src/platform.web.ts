/** The version of the app: on an iPhone, iPad or iPod the iOS one, otherwise the Android one. */
export const platform = /iPhone|iPad|iPod/.test(navigator.userAgent) ? 'ios' : 'android';
