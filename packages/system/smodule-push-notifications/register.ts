import {regEffectLoader, regModuleLoader} from '@lmco/core-runtime';
import {regAnonymousIdWatcher} from '@lmco/smodule-analytics';
import {setMarketingPushClient} from '@lmco/smodule-attribution';
import {regCustomerData} from '@lmco/smodule-auth';
import {EFFECTS_PREFIX, effects} from './src/effects';
import {pushNotifications} from './src/ids';
import {msgs} from './src/messages';
import {permissionsTracker} from './src/permission/ids';
import {pressedPushClient} from './src/pushes';

regModuleLoader(pushNotifications.moduleId, () => import('./src/module'));
regModuleLoader(permissionsTracker.moduleId, () => import('./src/permission/module'));
regEffectLoader(EFFECTS_PREFIX, () => import('./src/handlers'));

// A pressed push may start the app, and then decides where it opens.
if (pressedPushClient) setMarketingPushClient(pressedPushClient);

regAnonymousIdWatcher(() => pushNotifications.send(msgs.anonymousIdChanged()));

// Notifications that the phone still shows are for the customer who has signed out.
regCustomerData({clear: () => effects.dismissAll()});
