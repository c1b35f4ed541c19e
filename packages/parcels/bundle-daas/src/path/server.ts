import {PathDTOSchema, SlotsDTOSchema, ZoneDTOSchema} from '@lmco/smodule-daas-select-address';

export const ZoneHttpSchema = {key: 'DaasV2Zone', shape: ZoneDTOSchema};
export const PathHttpSchema = {key: 'DaasV2Path', shape: PathDTOSchema};
export const SlotsHttpSchema = {key: 'DaasV2Slots', shape: SlotsDTOSchema};
