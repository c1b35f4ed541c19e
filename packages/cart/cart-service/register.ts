import {regCustomerData} from '@lmco/smodule-auth';
import {PLACES_KEY} from './src/pickup-places';

regCustomerData({keys: [PLACES_KEY]});
