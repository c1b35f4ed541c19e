import type {SharedValue} from '@lmco/core-animation/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {AnimatedHeaderContainer, ButtonText, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly title: string;
  readonly onBackPress?: () => void;
  readonly scrollY: SharedValue<number>;
};

/** Scroll position in points at which the screen's own title is no longer visible. */
const TITLE_HIDDEN_AT_SCROLL_Y = 42;

export const FloatHeader = ({title, onBackPress, scrollY}: Props) => {
  const {styles} = useStyles(stylesheet, {hasBack: onBackPress !== undefined});
  return (
    <AnimatedHeaderContainer scrollY={scrollY} toggleAt={TITLE_HIDDEN_AT_SCROLL_Y} hasTabBar={!onBackPress}>
      <View style={styles.row}>
        {onBackPress ? (
          <ButtonText
            buttonTextStyle="primary"
            size="m"
            icon={IconNames.arrowsArrowLeft24}
            enableLeftPadding={false}
            disableAlignSelf
            accessibilityLabel={t('accessibility.backBtn')}
            onPress={onBackPress}
          />
        ) : null}
        <Typography.H4Bold numberOfLines={1} style={styles.title} testID="Title">
          {title}
        </Typography.H4Bold>
      </View>
    </AnimatedHeaderContainer>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {
    ...components.rowAI,
    gap: paddings.x6,
    paddingHorizontal: paddings.x8,
    variants: {hasBack: {true: {height: 64}, false: {height: 48}}},
  },
  title: {flexShrink: 1},
}));
