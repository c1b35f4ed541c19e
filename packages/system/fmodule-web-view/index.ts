export {
  backButtonPressedMsg,
  makeWebViewMessageReceived,
  searchButtonPressedMsg,
} from './src/ads-messages';
export {definitionId, EMERGENCY_WEBVIEW_SCREEN} from './src/ids';
export {moduleDefinition} from './src/module';
