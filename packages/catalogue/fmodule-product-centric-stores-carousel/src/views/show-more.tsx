import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {PICTURE_HEIGHT, TILE_WIDTH} from './measures';

type Props = {readonly testID?: string | undefined; readonly onPress: () => void};

/** Last item of the carousel, which opens the list of all stores. */
export const ShowMore = memo(({testID, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.tile} testID={combineTestID(testID, 'ShowMoreContainer')}>
      <View style={styles.button}>
        <ButtonRound
          size="m"
          style="secondary"
          icon={IconNames.chevronsChevronRight16}
          accessibilityLabel={t('showMore')}
          onPress={onPress}
          prefixTestID={combineTestID(testID, 'ShowMoreButton')}
        />
      </View>
      <Typography.BodyMBold
        aria-hidden
        // Customers expect the label to be a part of the button.
        onPress={onPress}
        numberOfLines={2}
        style={styles.label}
        testID={combineTestID(testID, 'ShowMoreLabel')}
      >
        {t('showMore')}
      </Typography.BodyMBold>
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  tile: {alignItems: 'center', width: TILE_WIDTH, gap: paddings.x2},
  button: {alignItems: 'center', justifyContent: 'center', height: PICTURE_HEIGHT},
  label: {textAlign: 'center'},
}));
