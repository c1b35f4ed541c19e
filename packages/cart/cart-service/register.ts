import {regCustomersOwn} from '@lmco/smodule-auth';
import {PLACES_KEY} from './src/pickup-places';

regCustomersOwn({keys: [PLACES_KEY]});
