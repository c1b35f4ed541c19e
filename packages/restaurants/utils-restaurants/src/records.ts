import {toDate} from '@lmco/core-utils';
import type {Store} from '@lmco/smodule-stores';
import {EVertical, mapRetailerDto, mapStoreDto} from '@lmco/smodule-stores';
import type {RestaurantDTO, RestaurantScheduleDTO} from './server';
import type {WorkSchedules} from './work-schedules';
import {mapWorkSchedules} from './work-schedules';

/** A restaurant as the app stores it. It is also a store, with the same cart and checkout. */
export type Restaurant = Omit<RestaurantDTO, keyof Store | 'workSchedules'> &
  Store & {
    readonly promoShield?: RestaurantDTO['promoShield'];
    readonly maxOlvaloyaltySpendPercent?: string | undefined;
    readonly workSchedules?: WorkSchedules | undefined;
  };

export const mapRestaurantRetailerDTO = mapRetailerDto;

const omitInvalidTime = (time: string | undefined): string | undefined =>
  time && !Number.isNaN(toDate(time).getTime()) ? time : undefined;

/**
 * Keeps these times as text, because only the original text contains the local time of the restaurant. Use
 * `toDate` to get a date.
 */
export const mapRestaurantScheduleDTO = <Schedule extends RestaurantScheduleDTO | undefined>(
  schedule: Schedule,
) =>
  schedule && {
    ...schedule,
    openingAt: omitInvalidTime(schedule.openingAt),
    closingAt: omitInvalidTime(schedule.closingAt),
  };

export const mapRestaurantDTO = (dto: RestaurantDTO): Restaurant => ({
  ...dto,
  ...mapStoreDto(dto),
  promoShield: dto.promoShield,
  schedule: mapRestaurantScheduleDTO(dto.schedule),
  maxOlvaloyaltySpendPercent: dto.maxOlvaloyaltySpendPercent ?? undefined,
  workSchedules: mapWorkSchedules(dto.workSchedules),
});

/** The data from lists of all kinds of stores is enough to open the restaurant's screen. */
export const makeRestaurantFromStore = (store: Store): Restaurant => ({
  ...store,
  promoShield: null,
  maxOlvaloyaltySpendPercent: store.maxOlvaloyaltySpendPercent ?? undefined,
  deliveryMethod: 'delivery_by_lumeco',
});

/** Whether it accepts no orders now. */
export const isPausedRestaurant = ({
  nextDelivery,
  vertical,
}: Pick<Store, 'nextDelivery' | 'vertical'>): boolean =>
  nextDelivery === null && vertical === EVertical.RESTAURANT;
