import {regEffect} from '@lmco/core-runtime';
import {effects} from './ids';
import {Surveys} from './surveys';

regEffect(effects.OpenSurvey, ({data: {uuid}}) => void Surveys.shared.openSurvey(uuid));
