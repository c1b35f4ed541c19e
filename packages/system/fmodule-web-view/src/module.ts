import {webView} from './ids';
import {init, update} from './update';

export const moduleDefinition = webView.define({init, update});
