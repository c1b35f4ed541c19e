import {regEffect} from '@lmco/core-runtime';
import {effects} from './effects';
import {InAppReviewModel} from './model';

regEffect(effects.openStore, () => InAppReviewModel.shared.openStore());
