import {m} from '@lmco/core-runtime';

/** Messages from an advertiser's page, and from the buttons around it, to the module that shows it. */
const msgs = m.messages({
  /** The text that the page has posted: a link for the app. */
  WEB_VIEW_MESSAGE_RECEIVED: m.payload<string>(),
  SEARCH_BUTTON_PRESSED: m.payload('void'),
  BACK_BUTTON_PRESSED: m.payload('void'),
});

export const makeWebViewMessageReceived = msgs.WEB_VIEW_MESSAGE_RECEIVED;
export const searchButtonPressedMsg = msgs.SEARCH_BUTTON_PRESSED();
export const backButtonPressedMsg = msgs.BACK_BUTTON_PRESSED();
