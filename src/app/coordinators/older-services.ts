import {getAnalyticsServices} from '@lmco/smodule-analytics';
import {getUserContainer} from '@lmco/smodule-user-info';
import {dependencies} from '@lmco/utils-views';

// Not in the register.ts files of these packages, because the first screen would load the services too.
dependencies.register('User', () => getUserContainer().User);
dependencies.register('analyticsService', () => getAnalyticsServices().analyticsService);
