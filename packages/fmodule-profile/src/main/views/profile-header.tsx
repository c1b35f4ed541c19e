/*
 * Draws the head of a profile: a round avatar, a title with an optional subtitle, and an arrow if
 * it can be pressed. While loading it shows grey shapes in the same row style instead. The loaded
 * content is built once and then wrapped either in a press area or in a plain view.
 */
import type {IconName} from '@lmco/dsgn-sstm';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Circle, Icon, PressArea, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {View} from 'react-native';

/**
 * Also sets the least height of the row and, halved to 28, the radius of the loading circle, so
 * the row doesn't shrink or jump when the data arrives.
 */
const AVATAR = 56;

type Props = {
  /** Whose profile it is. */
  readonly title: string;
  readonly subtitle?: string;
  /** Drawn in the circle; without one it holds the first letter of the title. */
  readonly iconName?: IconName;
  readonly isLoading?: boolean;
  /** Opens what can be changed here. */
  readonly onPress?: () => void;
  /** What a press does, read after whose profile it is. */
  readonly accessibilityLabel?: string;
  readonly testID?: string;
};

export const ProfileHeader = ({
  title,
  subtitle,
  iconName,
  isLoading = false,
  onPress,
  accessibilityLabel,
  testID,
}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {text} = theme.colors;
  // Nothing can be pressed during loading, even with onPress given, and the testID isn't set yet.
  if (isLoading) {
    return (
      <View style={styles.row}>
        <Skeleton padding={0}>
          <Circle radius={AVATAR / 2} backgroundColor={theme.colors.surface.surfaceSolidTertiary} />
          <View style={styles.lines}>
            <Rectangle width={160} height={20} radius={theme.roundings.x4} />
            <Rectangle width={120} height={14} radius={theme.roundings.x4} />
          </View>
        </Skeleton>
      </View>
    );
  }
  // Spreading the title splits it by code points, so a first character made of two UTF-16 units
  // isn't cut in half. An empty title leaves the circle empty. The letter doesn't grow with the
  // system font size, as the circle is fixed, and the circle is hidden from screen readers because
  // it only repeats the title.
  const content = (
    <>
      <View style={styles.avatar} aria-hidden>
        {iconName ? (
          <Icon name={iconName} color={text.onLightTextPrimary} />
        ) : (
          <Typography.H3Bold style={styles.letter} maxFontSizeMultiplier={1}>
            {[...title][0]?.toUpperCase()}
          </Typography.H3Bold>
        )}
      </View>
      <View style={styles.texts}>
        <Typography.H3Bold numberOfLines={2} testID={combineTestID(testID, 'Title')}>
          {title}
        </Typography.H3Bold>
        {subtitle ? <Typography.BodyM style={styles.subtitle}>{subtitle}</Typography.BodyM> : null}
      </View>
      {onPress ? <Icon name={IconNames.chevronsChevronRight24} color={text.textTertiary} /> : null}
    </>
  );
  // The label of the press area has to name the title and subtitle itself, and empty parts are
  // dropped: "Anna" without a subtitle and with the action "Edit" reads "Anna, Edit". Without
  // onPress the accessibilityLabel isn't used.
  return onPress ? (
    <PressArea
      onPress={onPress}
      aria-label={[title, subtitle, accessibilityLabel].filter(Boolean).join(', ')}
      testID={testID}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
    >
      {content}
    </PressArea>
  ) : (
    <View style={styles.row} testID={testID}>
      {content}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  row: {...components.rowAI, gap: paddings.x6, minHeight: AVATAR},
  avatar: {
    ...components.aic,
    justifyContent: 'center',
    width: AVATAR,
    height: AVATAR,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfaceAccent,
  },
  letter: {color: colors.text.onLightTextPrimary},
  texts: {flex: 1, gap: paddings.x1},
  lines: {flex: 1, gap: paddings.x4},
  subtitle: {color: colors.text.textSecondary},
  pressed: {opacity: 0.6},
}));
