import {endpoint} from '@lmco/smodule-http';
import {responseDTOSchema} from './format/schema';

export const StoreConditionsHttpSchema = {key: 'StoreConditions', shape: responseDTOSchema};

export const Endpoints = {storeConditions: () => endpoint`delivery-conditions`};
