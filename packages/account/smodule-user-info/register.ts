import {clickstreamSetProfile} from '@lmco/core-device';
import {regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {dependencies} from '@lmco/utils-views';
import {makeSetClickstreamUserInfoEffect} from './src/effects';
import {moduleDefinition} from './src/module';
import {moduleDefinition as segmentationDefinition} from './src/segments/module';
import {getUserContainer} from './src/user/container';

regModuleDefinition(moduleDefinition);
regModuleDefinition(segmentationDefinition);

declare module '@lmco/utils-views' {
  interface Dependencies {
    readonly User: ReturnType<typeof getUserContainer>['User'];
  }
}

dependencies.register('User', () => getUserContainer().User);

regEffect(makeSetClickstreamUserInfoEffect, ({data: {email, currentPhone, olvaIdUuid, olvaIdSub}}) =>
  clickstreamSetProfile({
    email: email || null,
    phone: currentPhone || null,
    olvaUUID: olvaIdUuid || null,
    olvaSUB: olvaIdSub || null,
  }),
);
