import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ShowAllCard} from '@lmco/dsgn-sstm/views';
import {preloadScreens} from '@lmco/smodule-navigation';
import {memo, useEffect} from 'react';
import {RESTAURANTS_ORDERED_LIST_SCREEN} from '../ids';
import {t} from '../texts';

type Props = {readonly onPress: () => void};

export const ViewAllButton = memo(({onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  useEffect(() => preloadScreens([RESTAURANTS_ORDERED_LIST_SCREEN]), []);
  return (
    <ShowAllCard
      title={t('shelf.viewAllButtonTitle')}
      onPress={onPress}
      style={styles.card}
      testID="OrderedShelfViewAll"
    />
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  card: {
    paddingLeft: paddings.x6,
    paddingRight: paddings.x4,
    // As high as the texts below the pictures, so that the button is centred beside the pictures.
    paddingBottom: paddings.x24 + paddings.x3,
  },
}));
