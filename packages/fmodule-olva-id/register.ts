// These stand first: the browser's build may leave out an import without names that follows one with names.
import './src/client/handlers';
import './src/apple-id/handlers';
import './src/screens';
import {regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {getAnalyticsServices} from '@lmco/smodule-analytics';
import {DEEPLINK_EVENT_TYPE, regEventHandler} from '@lmco/smodule-root';
import {moduleDefinition as accountDefinition} from './src/account/module';
import {createOlvaContainer, effects} from './src/analytics';
import {moduleDefinition as appTokenDefinition} from './src/app-token/module';
import {moduleDefinition as appleIdDefinition} from './src/apple-id/module';
import {moduleDefinition as attachDefinition} from './src/attach/module';
import {handleDeeplinks} from './src/auto/deeplink';
import {moduleDefinition as autoDefinition} from './src/auto/module';
import {moduleDefinition as savingIdDefinition} from './src/saving-id/module';

// Definitions only describe the modules; nothing starts until one is spawned by its id. They have
// to be registered before that, which is why this happens on import.
regModuleDefinition(savingIdDefinition);
regModuleDefinition(appleIdDefinition);
regModuleDefinition(appTokenDefinition);
regModuleDefinition(autoDefinition);
regModuleDefinition(attachDefinition);
regModuleDefinition(accountDefinition);

// The list narrows the handler to deeplinks, so other events don't reach it.
regEventHandler(handleDeeplinks, [DEEPLINK_EVENT_TYPE]);

// The event's name picks the method of the container, and missing data becomes an empty object.
// The container is built at each call, so it works with the analytics services as they are at that
// moment.
regEffect(effects.track, ({data: {event, data = {}}}) =>
  createOlvaContainer(getAnalyticsServices())[event](data),
);
