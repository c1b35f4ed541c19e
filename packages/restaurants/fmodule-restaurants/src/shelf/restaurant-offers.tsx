import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {usePageRefresh} from '@lmco/smodule-shelves/views';
import type {Restaurant} from '@lmco/utils-restaurants';
import {type ReactNode, useCallback, useEffect} from 'react';
import {moduleDefinitionId} from '../ids';
import type {Msg} from '../list/messages';
import {refresh} from '../list/messages';
import {restaurantsListSelector} from '../list/selectors';
import type {PublicState} from '../list/state';
import {t} from '../list/texts';
import {CoverBadges} from '../list/views/cover-badges';
import {getBadges} from '../list/views/restaurant-card';

/** By restaurant ID: badges for the picture, and the same as text for screen readers. */
export type ShelfOffers = ReadonlyMap<string, {readonly badges: ReactNode; readonly spokenNotes: string}>;

type Props = BoundProps<readonly Restaurant[], Msg> & {
  readonly isOlvaLoyaltyDisabled: boolean;
  readonly onChange: (offers: ShelfOffers) => void;
};

const OffersLoader = ({state: restaurants, dispatch, isOlvaLoyaltyDisabled, onChange}: Props) => {
  usePageRefresh(useCallback(() => dispatch(refresh), [dispatch]));
  useEffect(() => {
    const offers = restaurants.flatMap(restaurant => {
      // The screen already shows how much can be paid with bonuses.
      const badges = getBadges(
        {...restaurant, maxOlvaloyaltySpendPercent: undefined},
        {isOlvaLoyaltyDisabled, rarorodeBadgeText: t('rarorodeBadgeText')},
      );
      if (badges.length === 0) return [];
      const spokenNotes = badges.map(({text}) => text).join(', ');
      return [[restaurant.id, {badges: <CoverBadges badges={badges} />, spokenNotes}] as const];
    });
    onChange(new Map(offers));
  }, [restaurants, isOlvaLoyaltyDisabled, onChange]);
  return null;
};

/**
 * Loads the offers of restaurants for a screen that has already drawn their cards. Renders nothing itself.
 */
export const RestaurantOffers = connect<unknown, Msg, unknown, PublicState, readonly Restaurant[], Props>(
  moduleDefinitionId,
  OffersLoader,
  restaurantsListSelector,
);
