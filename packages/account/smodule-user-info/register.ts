import {clickstreamSetProfile} from '@lmco/core-device';
import {regEffect, regModuleDefinition, regModuleLoader} from '@lmco/core-runtime';
import {makeSetClickstreamUserInfoEffect} from './src/effects';
import {moduleDefinition} from './src/module';
import {moduleId as segmentationId} from './src/segments/ids';
import type {getUserContainer} from './src/user/container';

regModuleDefinition(moduleDefinition);
regModuleLoader(segmentationId, () => import('./src/segments/module'));

declare module '@lmco/utils-views' {
  interface Dependencies {
    readonly User: ReturnType<typeof getUserContainer>['User'];
  }
}

regEffect(makeSetClickstreamUserInfoEffect, ({data: {email, currentPhone, olvaIdUuid, olvaIdSub}}) =>
  clickstreamSetProfile({
    email: email || null,
    phone: currentPhone || null,
    olvaUUID: olvaIdUuid || null,
    olvaSUB: olvaIdSub || null,
  }),
);
