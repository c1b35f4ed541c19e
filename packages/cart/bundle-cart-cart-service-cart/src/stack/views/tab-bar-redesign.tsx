import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../../texts';
import type {CustomTabBarRedesignProps} from './custom-tab-bar';
import {CustomTabBarRedesign, TAB_HEIGHT} from './custom-tab-bar';

type Props = CustomTabBarRedesignProps & {
  readonly onGoBack: () => void;
  /** Whether the stores aren't known yet. */
  readonly isLoading?: boolean;
};

/** The top of the cart: the tabs of its stores, and the close button. */
export const TabBarRedesign = ({onGoBack, isLoading = false, ...strip}: Props) => {
  const {length} = strip.navigationState.routes;
  const {styles, theme} = useStyles(stylesheet, {isSingle: length === 1 || isLoading});
  return (
    <View style={styles.bar}>
      {length > 0 ? (
        <CustomTabBarRedesign {...strip} />
      ) : isLoading ? (
        <View style={styles.tab}>
          <Skeleton padding={0}>
            <Rectangle width={156} height={TAB_HEIGHT} radius={theme.roundings.x8} />
          </Skeleton>
        </View>
      ) : (
        <Typography.H4Bold style={styles.title}>{t('title')}</Typography.H4Bold>
      )}
      <ButtonRound
        icon="lineCross24"
        style="secondary"
        size="m"
        onPress={onGoBack}
        accessibilityLabel={t('accessibility.closeCart')}
        prefixTestID={strip.testID}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}, {insets}) => ({
  bar: {
    ...components.rowAI,
    zIndex: 1,
    gap: paddings.x4,
    marginBottom: -paddings.x10,
    paddingTop: insets.top + paddings.x6,
    paddingBottom: paddings.x6,
    paddingRight: paddings.x8,
    borderBottomLeftRadius: roundings.x10,
    borderBottomRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {isSingle: {true: {paddingBottom: paddings.x4}}},
  },
  tab: {flex: 1, marginLeft: paddings.x6},
  title: {flex: 1, paddingLeft: paddings.x8},
}));
