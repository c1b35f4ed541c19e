import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Decoration, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {preloadScreens} from '@lmco/smodule-navigation';
import {memo, useEffect} from 'react';
import {RESTAURANTS_ORDERED_LIST_SCREEN} from '../ids';
import {t} from '../texts';

type Props = {readonly onPress: () => void};

/** Ends the shelf: the word and the room around the button can be pressed too. */
export const ViewAllButton = memo(({onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  useEffect(() => preloadScreens([RESTAURANTS_ORDERED_LIST_SCREEN]), []);
  return (
    <PressArea
      onPress={onPress}
      accessibilityLabel={t('shelf.viewAllButtonTitle')}
      style={styles.column}
      testID="OrderedShelfViewAll"
    >
      <Decoration>
        <ButtonRound size="m" style="secondary" icon={IconNames.chevronsChevronRight16} />
      </Decoration>
      <Typography.BodyMBold style={styles.title}>{t('shelf.viewAllButtonTitle')}</Typography.BodyMBold>
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  column: {
    alignItems: 'center',
    justifyContent: 'center',
    height: '100%',
    gap: paddings.x4,
    paddingLeft: paddings.x6,
    paddingRight: paddings.x4,
    // The room of the lines under the pictures: the button stands beside the middle of these.
    paddingBottom: paddings.x24 + paddings.x3,
  },
  title: {color: colors.text.textPrimary},
}));
