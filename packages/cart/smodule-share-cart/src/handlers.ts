import {regEffect} from '@lmco/core-runtime';
import {effectMsgs} from './ids';
import {ShareCartModule} from './share-cart-module';

regEffect(effectMsgs.shareCart, ({data}) => ShareCartModule.shared.shareCart(data));
