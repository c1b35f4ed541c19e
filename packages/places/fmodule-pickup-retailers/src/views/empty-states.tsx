import {createStyleSheet, EIllustrations, type SurfaceColorToken, useStyles} from '@lmco/dsgn-sstm';
import {ListEmpty, type ListEmptyProps} from '@lmco/dsgn-sstm/views';
import {useCallback} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {cityChangeStarted, refreshData} from '../messages';
import {t} from '../texts';
import {PickupGroupsSkeleton} from './pickup-groups-skeleton';

type NotFoundProps = {
  readonly minHeight?: number;
  readonly onRefresh: () => void;
  readonly imageSource?: ListEmptyProps['emptyImage'];
  readonly testID?: string;
  readonly title?: string;
  readonly subTitle?: string;
  readonly buttonLabel?: string;
  readonly headerMarginTop?: number;
  readonly backgroundColor?: SurfaceColorToken;
};

export const NotFound = ({
  minHeight,
  onRefresh,
  imageSource = EIllustrations.IllustrationRedesignZeroScreenNotFound,
  testID,
  title,
  subTitle,
  buttonLabel,
  headerMarginTop,
  backgroundColor = 'surfacePrimary',
}: NotFoundProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.notFound, {minHeight, marginTop: headerMarginTop}]} testID={testID}>
      <ListEmpty
        emptyImage={imageSource}
        title={title || t('foundNothing')}
        description={subTitle}
        textButtonTitle={buttonLabel || t('refresh')}
        onPressTextButton={onRefresh}
        backgroundColor={backgroundColor}
        prefixTestID={testID}
      />
    </View>
  );
};

type Dispatch = (message: Msg) => void;

/** Shown if the list is loading or has failed to load. */
export const ListEmptyComponent = ({
  isLoading,
  dispatch,
}: {
  readonly isLoading: boolean;
  readonly dispatch: Dispatch;
}) => {
  const {styles} = useStyles(stylesheet);
  if (isLoading) return <PickupGroupsSkeleton />;
  return (
    <View style={styles.noInternet}>
      <NotFound
        title={t('titleNoInternet')}
        subTitle={t('tryToRefreshPage')}
        buttonLabel={t('refresh')}
        imageSource={EIllustrations.IllustrationRedesignZeroScreen404}
        minHeight={50}
        backgroundColor="surfaceSolidSecondary"
        onRefresh={() => dispatch(refreshData({}))}
        testID="PickupNoInternet"
      />
    </View>
  );
};

/** Returns the component for an empty list. */
export const useListEmptyComponent = ({
  isInitialLoading,
  dispatch,
}: {
  readonly isInitialLoading: boolean;
  readonly dispatch: Dispatch;
}) => {
  const {styles, theme} = useStyles(stylesheet);
  const lift = -theme.paddings.x6;
  return useCallback(
    () =>
      isInitialLoading ? (
        <PickupGroupsSkeleton />
      ) : (
        <View style={styles.flex}>
          <NotFound
            subTitle={t('map.changePickupAddress')}
            buttonLabel={t('map.chooseCity')}
            minHeight={50}
            headerMarginTop={lift}
            onRefresh={() => dispatch(cityChangeStarted())}
            testID="PickupNotFound"
          />
        </View>
      ),
    [isInitialLoading, dispatch, lift, styles],
  );
};

const HEADER_HEIGHT = 56;
const SEARCH = 64;
const CITY_HEIGHT = 38;

const stylesheet = createStyleSheet((_theme, {insets, screen}) => ({
  notFound: {flexGrow: 1, justifyContent: 'center'},
  noInternet: {
    height: screen.height - insets.top - HEADER_HEIGHT - SEARCH - CITY_HEIGHT,
    justifyContent: 'center',
  },
  flex: {flex: 1},
}));
