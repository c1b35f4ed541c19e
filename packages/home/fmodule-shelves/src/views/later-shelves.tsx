import {AdsShelfWrapper} from '@lmco/fmodule-ads/views';
import {BusinessLunchEntrypoint} from '@lmco/fmodule-business-lunch/views';
import {StoriesShelf as Stories} from '@lmco/fmodule-inappstories/views';
import {PromotionsShelf as Promotions} from '@lmco/fmodule-promotions/views';
import {RaffleEntryPointBannerShelve} from '@lmco/smodule-raffle-entry-point/views';
import {useIsComponentOnScreenScrollReaction} from '@lmco/utils-views/views';
import {useEffect, useState} from 'react';
import {View} from 'react-native';
import type {ShelfProps} from './shelf-props';

type LunchProps = Pick<ShelfProps, 'markAsVisible'> & {
  /** None where nobody may see lunches; still missing while the page starts one. */
  readonly instanceID?: string | null | undefined;
  readonly isInSight?: boolean;
};

export const BusinessLunchShelf = ({markAsVisible, instanceID, isInSight}: LunchProps) => {
  useEffect(markAsVisible, [markAsVisible]);
  return instanceID === null ? null : (
    <BusinessLunchEntrypoint instanceID={instanceID} isInSight={isInSight} />
  );
};

// What other features show on the main page, each by its own means.

export const LunchShelf = ({markAsVisible, comboLunchInstanceId, scrollY}: ShelfProps) => {
  const [isInSight, setInSight] = useState(false);
  const place = useIsComponentOnScreenScrollReaction({
    scrollY,
    needToMeasureInWindow: true,
    onChange: setInSight,
  });
  return (
    <View {...place}>
      <BusinessLunchShelf
        markAsVisible={markAsVisible}
        instanceID={comboLunchInstanceId}
        isInSight={isInSight}
      />
    </View>
  );
};

export const AdsShelf = ({shelf, markAsVisible, testID}: ShelfProps) => (
  <AdsShelfWrapper shelfCode={shelf.code} markAsVisible={markAsVisible} testID={testID} />
);

export const StoriesShelf = ({shelf, scrollY}: ShelfProps) => (
  <Stories tags={[shelf.code]} scrollY={scrollY} />
);

export const PromotionsShelf = ({shelf, testID}: ShelfProps) => (
  <Promotions title={shelf.title} shelfCode={shelf.code} testID={testID} />
);

export const RaffleShelf = ({markAsVisible}: ShelfProps) => (
  <RaffleEntryPointBannerShelve markAsVisible={markAsVisible} />
);
