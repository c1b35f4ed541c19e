import {toDate} from '@lmco/core-utils';
import type {Store} from '@lmco/smodule-stores';
import {EVertical, mapRetailerDto, mapStoreDto} from '@lmco/smodule-stores';
import type {RestaurantDTO, RestaurantScheduleDTO} from './server';
import type {WorkSchedules} from './work-schedules';
import {mapWorkSchedules} from './work-schedules';

/** A restaurant as the app knows it. It is a store too, with the same cart and checkout. */
export type Restaurant = Omit<RestaurantDTO, keyof Store | 'workSchedules'> &
  Store & {
    readonly promoShield?: RestaurantDTO['promoShield'];
    readonly maxOlvaloyaltySpendPercent?: string | undefined;
    readonly workSchedules?: WorkSchedules | undefined;
  };

export const mapRestaurantRetailerDTO = mapRetailerDto;

const keepReadable = (time: string | undefined): string | undefined =>
  time && !Number.isNaN(toDate(time).getTime()) ? time : undefined;

/**
 * `toDate` makes moments of these times. They stay written as they came, since only so do they tell what the clocks show
 * where the restaurant is.
 */
export const mapRestaurantScheduleDTO = <Schedule extends RestaurantScheduleDTO | undefined>(
  schedule: Schedule,
) =>
  schedule && {
    ...schedule,
    openingAt: keepReadable(schedule.openingAt),
    closingAt: keepReadable(schedule.closingAt),
  };

export const mapRestaurantDTO = (dto: RestaurantDTO): Restaurant => ({
  ...dto,
  ...mapStoreDto(dto),
  promoShield: dto.promoShield,
  schedule: mapRestaurantScheduleDTO(dto.schedule),
  maxOlvaloyaltySpendPercent: dto.maxOlvaloyaltySpendPercent ?? undefined,
  workSchedules: mapWorkSchedules(dto.workSchedules),
});

/** What lists of all kinds of stores know of it is enough to open its page. */
export const makeRestaurantFromStore = (store: Store): Restaurant => ({
  ...store,
  promoShield: null,
  maxOlvaloyaltySpendPercent: store.maxOlvaloyaltySpendPercent ?? undefined,
  deliveryMethod: 'delivery_by_lumeco',
});

/** It takes no orders now. */
export const isPausedRestaurant = ({
  nextDelivery,
  vertical,
}: Pick<Store, 'nextDelivery' | 'vertical'>): boolean =>
  nextDelivery === null && vertical === EVertical.RESTAURANT;
