import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {t} from '../texts';

type Props = {readonly count: number; readonly onPress: () => void};

/** Tells of goods that are sold out further down, and leads there. */
export const SoldOutHint = memo(({count, onPress}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PressArea role="button" onPress={onPress} style={styles.box} testID="SoldOutHint">
      <Typography.BodySBold>{t('hint.soldOut', {count})}</Typography.BodySBold>
      <Icon name={IconNames.chevronsChevronDown24} size={16} color={theme.colors.text.textSecondary} />
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, shadows, colors: {surface}}) => ({
  box: {
    ...components.rowAI,
    alignSelf: 'center',
    gap: paddings.x2,
    marginBottom: paddings.x4,
    paddingVertical: paddings.x4,
    paddingHorizontal: paddings.x6,
    borderRadius: roundings.x6,
    backgroundColor: surface.surfacePrimary,
    ...shadows.Soft.S,
  },
}));
