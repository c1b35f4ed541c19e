import {adsWebView} from './ids';
import {init, update} from './update';

export const moduleDefinition = adsWebView.define({init, update});
