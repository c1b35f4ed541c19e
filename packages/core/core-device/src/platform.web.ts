/** Which of its two products the app is: in a browser, the one of that phone. */
export const platform = /iPhone|iPad|iPod/.test(navigator.userAgent) ? 'ios' : 'android';
