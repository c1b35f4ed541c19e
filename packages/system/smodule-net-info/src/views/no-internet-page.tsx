import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {EIllustrations, EPaddings} from '@lmco/dsgn-sstm';
import {ButtonRound, ListEmptyComponent} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {getPageTexts} from '../texts';

type Props = {
  readonly onRefresh: () => void;
  readonly onBackPress?: () => void;
  readonly testID?: string;
  readonly isLoading?: boolean;
  readonly hasTabs?: boolean;
};

/** Replaces a screen that couldn't load because there is no connection. */
export const NoInternetPage = ({onRefresh, onBackPress, testID, isLoading, hasTabs}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.page}>
      {onBackPress ? (
        <View style={styles.back}>
          <ButtonRound icon="arrowsArrowLeft16" onPress={onBackPress} size="m" style="white" />
        </View>
      ) : null}
      <ListEmptyComponent
        {...getPageTexts()}
        emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
        hasTabs={hasTabs}
        isLoading={isLoading}
        onPress={onRefresh}
        testID={testID}
      />
    </View>
  );
};

const stylesheet = createStyleSheet((_, {insets}) => ({
  page: {flex: 1},
  back: {
    position: 'absolute',
    top: insets.top,
    paddingTop: EPaddings.x4,
    paddingLeft: EPaddings.x8,
    zIndex: 2,
  },
}));
