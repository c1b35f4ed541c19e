// All modules for the sign-in with the bank's id or with Apple. They load together when the first of them is
// needed.
import './client/handlers';
import './apple-id/handlers';
import {regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {getAnalyticsServices} from '@lmco/smodule-analytics';
import {moduleDefinition as accountDefinition} from './account/module';
import {createOlvaContainer, effects} from './analytics';
import {moduleDefinition as appTokenDefinition} from './app-token/module';
import {moduleDefinition as appleIdDefinition} from './apple-id/module';
import {moduleDefinition as attachDefinition} from './attach/module';
import {moduleDefinition as autoDefinition} from './auto/module';
import {moduleDefinition as savingIdDefinition} from './saving-id/module';

regModuleDefinition(savingIdDefinition);
regModuleDefinition(appleIdDefinition);
regModuleDefinition(appTokenDefinition);
regModuleDefinition(autoDefinition);
regModuleDefinition(attachDefinition);
regModuleDefinition(accountDefinition);

regEffect(effects.track, ({data: {event, data = {}}}) =>
  createOlvaContainer(getAnalyticsServices())[event](data),
);
