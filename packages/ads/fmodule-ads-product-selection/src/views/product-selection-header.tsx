import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ButtonText, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {AdsMarker} from '@lmco/fmodule-ads-banners/views';
import {ListSortButton} from '@lmco/fmodule-products-filters/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {HeaderState} from '../header/state';
import {getOrdInfo} from '../header/update';
import {t} from '../texts';
import type {HeaderControls} from './use-controls';

/** Has the same height as a line of text and the promo code. */
export const ProductSelectionHeaderSkelton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.skeleton} testID="ProductSelectionHeaderSkeleton">
      <Skeleton padding={0}>
        <Rectangle width={216} height={32} radius={8} />
        <Rectangle width={176} height={24} radius={8} />
      </Skeleton>
    </View>
  );
};

type CodeProps = {readonly code: string; readonly isApplied: boolean; readonly onPress: () => void};

/** The promo code of the selection. A press applies it to the next order. */
export const PromotionCodeButton = ({code, isApplied, onPress}: CodeProps) => (
  <ButtonDefault
    size="m"
    buttonStyle="secondary"
    title={code}
    icon={{name: isApplied ? IconNames.lineCheck16 : IconNames.generalCopy16, position: 'right'}}
    accessibilityLabel={t(isApplied ? 'copied' : 'copy', {code})}
    onPress={onPress}
    prefixTestID="SelectionPromocode"
  />
);

type Props = {
  readonly state: HeaderState;
  /** Whether there are several sort options. */
  readonly canSort: boolean;
  readonly controls: HeaderControls;
  readonly onSortPress: () => void;
};

/** The description of the selection, its promo code and the sorting. It scrolls with the products. */
export const ProductSelectionHeader = memo(({state, canSort, controls, onSortPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (state.type === 'LOADING') return <ProductSelectionHeaderSkelton />;
  const metadata = state.type === 'READY' ? state.data.metadata : undefined;
  if (!metadata && !canSort) return null;
  const ordInfo = metadata && getOrdInfo(metadata);
  const marker = (
    <AdsMarker
      align="none"
      variant={ordInfo?.markerVariant}
      ageRestriction={ordInfo?.ageRestriction}
      onPress={ordInfo?.ordCreativeMarker ? controls.onAdsMarkerPress : undefined}
      testID="SelectionAds"
    />
  );
  return (
    <View style={styles.header} testID="ProductSelectionHeader">
      {metadata?.subtitle ? (
        <View style={styles.line}>
          <Typography.BodyM style={styles.subtitle}>{metadata.subtitle}</Typography.BodyM>
          {marker}
        </View>
      ) : null}
      <View style={styles.buttons}>
        {canSort ? <ListSortButton onPress={onSortPress} /> : null}
        {state.type === 'READY' && metadata?.promocode ? (
          <PromotionCodeButton
            code={metadata.promocode}
            isApplied={state.data.isPromocodeApplied}
            onPress={controls.onPromotionPressed}
          />
        ) : null}
        {metadata?.termsUrl ? (
          <ButtonText
            size="m"
            buttonTextStyle="secondary"
            title={t('terms')}
            enableLeftPadding={false}
            enableRightPadding={false}
            onPress={controls.onAgreementLinkPressed}
            prefixTestID="SelectionTerms"
          />
        ) : null}
        {metadata?.subtitle ? null : marker}
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => {
  const islandStyle = {
    marginBottom: paddings.x4,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  } as const;
  return {
    skeleton: {
      ...components.hidden,
      ...islandStyle,
      justifyContent: 'center',
      gap: paddings.x4,
      height: 94,
      paddingHorizontal: paddings.x8,
    },
    header: {...islandStyle, gap: paddings.x6, padding: paddings.x8},
    line: {...components.rowAI, gap: paddings.x6},
    buttons: {...components.rowAI, flexWrap: 'wrap', gap: paddings.x4},
    subtitle: {flex: 1, color: colors.text.textSecondary},
  };
});
