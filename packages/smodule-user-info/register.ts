import {clickstreamSetProfile} from '@lmco/core-device';
import {regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {makeSetClickstreamUserInfoEffect} from './src/effects';
import {moduleDefinition} from './src/module';
import {moduleDefinition as segmentationDefinition} from './src/segments/module';

regModuleDefinition(moduleDefinition);
regModuleDefinition(segmentationDefinition);

regEffect(makeSetClickstreamUserInfoEffect, ({data: {email, currentPhone, olvaIdUuid, olvaIdSub}}) =>
  clickstreamSetProfile({
    email: email || null,
    phone: currentPhone || null,
    olvaUUID: olvaIdUuid || null,
    olvaSUB: olvaIdSub || null,
  }),
);
