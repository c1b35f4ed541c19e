import {EIllustrations} from '@lmco/dsgn-sstm';
import {BannerNotification, ListEmptyComponent, ZeroScreen} from '@lmco/dsgn-sstm/views';
import {lowerFirst} from '@lmco/utils-formatters';
import {combineTestID} from '@lmco/utils-views';
import {useWaiting} from '@lmco/utils-views/views';
import {memo} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {rateTexts, t} from '../texts';

export type ShippingMethod = 'by_courier' | 'pickup';

type FullScreenErrorProps = {
  readonly isReloading: boolean;
  readonly reload: () => unknown;
  readonly testID?: string;
};

/** Shown if nothing could be loaded. */
export const FullScreenError = memo<FullScreenErrorProps>(({isReloading, reload, testID}) => {
  const [isWaiting, run] = useWaiting(async () => reload());
  return (
    <ZeroScreen
      illustration={EIllustrations.IllustrationRedesignZeroScreen404}
      title={t('errorPage.title')}
      subtitle={t('errorPage.subTitle')}
      primaryButton={{
        title: {text: t('errorPage.refresh'), style: 'semibold'},
        onPress: () => void run(),
        isLoading: isReloading || isWaiting,
        prefixTestID: combineTestID(testID, 'Button'),
      }}
    />
  );
});

/** Shown instead of the time slots of one day. */
export const ShippingRatesLoadingError = memo<{readonly reload: () => void; readonly isReloading?: boolean}>(
  ({reload, isReloading = false}) => (
    <ListEmptyComponent
      emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
      title={rateTexts('errors.titleNoInternet')}
      description={rateTexts('errors.tryToRefreshPage')}
      buttonText={rateTexts('buttons.refresh')}
      isLoading={isReloading}
      onPress={reload}
    />
  ),
);

export const NoShippingRatesForDay = memo<{readonly shippingMethod: ShippingMethod}>(({shippingMethod}) => (
  <ListEmptyComponent
    emptyImage={EIllustrations.IllustrationRedesignZeroScreenEmpty}
    title={rateTexts(`noShippingRatesForDay.title.${shippingMethod}`)}
    description={rateTexts('noShippingRatesForDay.description')}
  />
));

type NotificationProps = {
  /** "Завтра, 24 декабря" */
  readonly day: string;
  readonly isPickup: boolean;
  readonly style?: StyleProp<ViewStyle>;
};

/** Says why the first day isn't today. */
export const ShippingNotification = memo<NotificationProps>(({day, isPickup, style}) => (
  <View style={style}>
    <BannerNotification
      title={t(isPickup ? 'notificationTitlePickup' : 'notificationTitle', {
        date: lowerFirst(day),
      })}
      description={t(isPickup ? 'notificationDescriptionPickup' : 'notificationDescription')}
    />
  </View>
));
