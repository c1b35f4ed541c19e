import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

type Props = {
  readonly title: string;
  readonly onMorePress: () => void;
  /** Says which heading the button belongs to, for screen readers. */
  readonly moreLabel: string;
};

/** Title of a part of a combo, with a button that opens its menu. */
export const Heading = memo(({title, onMorePress, moreLabel}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Typography.H4Bold accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {title}
      </Typography.H4Bold>
      <PressArea
        aria-label={moreLabel}
        drawnHeight={SIZE}
        onPress={onMorePress}
        style={({pressed}) => [styles.more, pressed && styles.pressed]}
      >
        <Icon name={IconNames.generalMore24} color={theme.colors.text.textTertiary} />
      </PressArea>
    </View>
  );
});

const SIZE = 40;

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x4, marginTop: -paddings.x2, marginBottom: paddings.x4},
  title: {flex: 1},
  more: {...components.aic, justifyContent: 'center', width: SIZE, height: SIZE, marginRight: -paddings.x4},
  pressed: {opacity: 0.6},
}));
