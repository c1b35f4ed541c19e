import {regNativePackages} from '@lmco/core-device';
import {regEffectLoader, regModuleDefinition} from '@lmco/core-runtime';
import {retryUntilSuccess} from '@lmco/core-utils';
import {createClickstream} from './src/delivery/clickstream';
import {moduleDefinition} from './src/module';
import type {AnalyticsService} from './src/services/service';

// The module runs from the first moment, so that no event is lost. The code that sends events loads when the
// customer sees the app.
regModuleDefinition(moduleDefinition);
regNativePackages({clickstreamModule: {version: '1.0.0', module: createClickstream()}});

declare module '@lmco/utils-views' {
  interface Dependencies {
    readonly analyticsService: AnalyticsService;
  }
}

let delivery: Promise<unknown> | undefined;

// On a bad network, the events wait for this code and keep their order.
regEffectLoader('@shared-analytics/effects', () => {
  delivery ??= retryUntilSuccess(() => import('./src/delivery/register'));
  return delivery;
});
