import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {CostRow, TotalRow} from '@lmco/fmodule-checkout-components/views';
import {
  getCurrentOrderFromStateProvider,
  getPriceToPay,
  getPromotionDiscount,
} from '@lmco/smodule-current-order';
import {View} from 'react-native';
import {t} from '../../texts';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {SelectedState} from '../state';

const currentOrder = createMemo(() => getCurrentOrderFromStateProvider(stateProvider));

type Props = {
  readonly code: string;
  readonly state: SelectedState;
  readonly dispatch: (msg: Msg) => void;
};

/** The applied code, the amount that it saves, and the remaining total. */
export const AppliedCode = ({code, state, dispatch}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {state: order} = useSignal(currentOrder);
  const {isCancelling, isInputReadOnly, errorMessage, isAppliedPromotionHasLegal} = state;
  const isUpdating = isCancelling || isInputReadOnly;
  return (
    <View style={styles.applied}>
      <View style={styles.row} testID="AppliedPromocode">
        <Icon name={IconNames.offerDiscountStar24} color={theme.colors.surface.surfaceBadgeGreen} />
        <View style={styles.texts}>
          <Typography.BodyMBold>{code}</Typography.BodyMBold>
          <Typography.BodyS style={styles.quiet}>{order?.promotionCodes[0]?.description}</Typography.BodyS>
          {isAppliedPromotionHasLegal ? (
            <PressArea
              aria-label={t('accessibility.terms')}
              onPress={() => dispatch(msgs.termsPressed())}
              drawnHeight={TERMS_HEIGHT}
              style={({pressed}) => [styles.terms, pressed && styles.pressed]}
              testID="PromocodeTerms"
            >
              <Typography.BodyS style={styles.link}>{t('terms')}</Typography.BodyS>
            </PressArea>
          ) : null}
        </View>
        <ButtonDefault
          size="m"
          buttonStyle="white"
          title={t('cancel')}
          accessibilityLabel={t('accessibility.cancel', {code})}
          isLoading={isCancelling}
          isDisabled={isUpdating}
          onPress={() => dispatch(msgs.cancelPromocode())}
          prefixTestID="PromocodeCancel"
        />
      </View>
      {errorMessage ? (
        <Typography.BodyM style={styles.error} role="alert">
          {t('refused', {code: state.lastTriedCode ?? '', reason: errorMessage})}
        </Typography.BodyM>
      ) : null}
      <CostRow
        title={t('title')}
        value={getPromotionDiscount(order)}
        isDiscount
        isUpdating={isUpdating}
        valueTestId="PromocodeDiscount"
      />
      <TotalRow value={getPriceToPay(order)} isUpdating={isUpdating} testID="PromocodeTotal" />
    </View>
  );
};

const TERMS_HEIGHT = 20;

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  applied: {gap: paddings.x6, paddingHorizontal: paddings.x8},
  row: {
    ...components.rowAI,
    gap: paddings.x6,
    padding: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  texts: {flex: 1},
  quiet: {color: colors.text.textSecondary},
  terms: {alignSelf: 'flex-start'},
  pressed: {opacity: 0.6},
  link: {textDecorationLine: 'underline'},
  error: {color: colors.text.textNegative},
}));
