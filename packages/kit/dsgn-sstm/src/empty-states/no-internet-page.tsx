import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {ButtonRound} from '../buttons/button-round';
import {IconNames} from '../icons/names';
import {NO_INTERNET_IMG} from '../images/placeholders';
import {t} from '../texts';
import {ListEmpty} from './list-empty';

export interface NoInternetPageProps {
  onRefresh: () => void;
  onBackPress?: () => void;
  isLoading?: boolean;
  prefixTestID?: string;
}

/** Replaces a screen that couldn't load without a connection. */
export const NoInternetPage = memo<NoInternetPageProps>(
  ({onRefresh, onBackPress, isLoading, prefixTestID}) => {
    const {styles} = useStyles(stylesheet);
    return (
      <View style={styles.page} testID={combineTestID(prefixTestID, 'NoInternetPage')}>
        {onBackPress && (
          <View style={styles.back}>
            <ButtonRound style="white" size="m" icon={IconNames.arrowsArrowLeft16} onPress={onBackPress} />
          </View>
        )}
        <ListEmpty
          emptyImage={NO_INTERNET_IMG}
          title={t('noInternetPage.titleNoInternet')}
          description={t('noInternetPage.noInternet')}
          buttonText={t('noInternetPage.refresh')}
          onPress={onRefresh}
          isLoading={isLoading}
          prefixTestID={prefixTestID}
        />
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  page: {flex: 1},
  back: {position: 'absolute', top: insets.top, paddingLeft: paddings.x8, zIndex: 2},
}));
