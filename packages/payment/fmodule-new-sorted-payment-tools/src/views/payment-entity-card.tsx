import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {PaymentTool} from '@lmco/smodule-payments';
import {EPaymentToolKind, extractLastFourDigits, isDisabled} from '@lmco/smodule-payments';
import {memo} from 'react';
import type {LayoutChangeEvent} from 'react-native';
import {View} from 'react-native';
import {getAccessibilityLabel, getShortToolTitle, getToolTitle, parseBonuses, spellOutBadge} from '../titles';
import {
  BANK_LOGO_HEIGHT,
  BANK_LOGO_WIDTH,
  CARD_BORDER_WIDTH,
  CARD_BORDER_WIDTH_SELECTED,
  CARD_DISABLED_OPACITY,
  CARD_HEIGHT,
  CARD_RADIUS,
  MAX_CARD_WIDTH,
  MIN_BADGE_HEIGHT,
  MIN_CARD_WIDTH,
} from './measures';
import {ToolLogo} from './tool-logo';

type PaymentEntityCardProps = {
  readonly tool: PaymentTool;
  readonly isSelected: boolean;
  readonly onPress: (tool: PaymentTool) => void;
  readonly onBadgeLayout?: (event: LayoutChangeEvent) => void;
  readonly testID?: string;
};

/** A payment tool. If it can't be chosen now, it is pale, but a press still says why. */
export const PaymentEntityCard = memo<PaymentEntityCardProps>(
  ({tool, isSelected, onPress, onBadgeLayout, testID}) => {
    const isToolDisabled = isDisabled(tool);
    const {styles, theme} = useStyles(stylesheet, {isSelected, isToolDisabled});
    const badge = tool.badges.find(({text}) => text !== '')?.text;
    const bonuses = parseBonuses(badge);
    const label = getAccessibilityLabel({
      lastDigits: extractLastFourDigits(tool.name),
      isOlvaPay: tool.kind === EPaymentToolKind.OLVA_PAY && tool.type === 'UPI',
      title: getToolTitle(tool),
      description: tool.disabledSelectionText ?? spellOutBadge(badge),
    });
    return (
      <PressArea
        role="radio"
        aria-checked={isSelected}
        aria-label={label.trim()}
        onPress={() => onPress(tool)}
        testID={testID}
        style={({pressed}) => [styles.card, pressed && styles.pressed]}
      >
        <View style={styles.logos}>
          <ToolLogo uri={tool.logo} />
          {tool.data.bankLogo ? (
            <ToolLogo uri={tool.data.bankLogo} width={BANK_LOGO_WIDTH} height={BANK_LOGO_HEIGHT} />
          ) : null}
        </View>
        <Typography.BodySBold numberOfLines={1}>{getShortToolTitle(tool)}</Typography.BodySBold>
        {badge ? (
          <View style={styles.badgePlace}>
            <View style={styles.badge} onLayout={onBadgeLayout}>
              <Typography.BodyXxsBold style={styles.badgeText} numberOfLines={1}>
                {bonuses > 0 ? `+${bonuses}` : badge}
              </Typography.BodyXxsBold>
              {bonuses > 0 ? (
                <Icon
                  name={IconNames.paymentVekto12}
                  size={MARK_SIZE}
                  color={theme.colors.text.inverseTextPrimary}
                />
              ) : null}
            </View>
          </View>
        ) : null}
      </PressArea>
    );
  },
);

const PADDING = 10;
const MARK_SIZE = 10;

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  card: {
    minWidth: MIN_CARD_WIDTH,
    maxWidth: MAX_CARD_WIDTH,
    height: CARD_HEIGHT,
    borderRadius: CARD_RADIUS,
    justifyContent: 'space-between',
    backgroundColor: surface.surfacePrimary,
    variants: {
      // The border reduces the padding, so that nothing moves.
      isSelected: {
        true: {
          borderWidth: CARD_BORDER_WIDTH_SELECTED,
          padding: PADDING - CARD_BORDER_WIDTH_SELECTED,
          borderColor: surface.surfaceAccentBlack,
        },
        false: {
          borderWidth: CARD_BORDER_WIDTH,
          padding: PADDING - CARD_BORDER_WIDTH,
          borderColor: surface.surfaceSolidTertiary,
        },
      },
      isToolDisabled: {true: {opacity: CARD_DISABLED_OPACITY}},
    },
  },
  pressed: {backgroundColor: surface.surfaceSolidSecondary},
  logos: components.rowAISB,
  // Centred on the upper edge of the card, whatever the font size is.
  badgePlace: {position: 'absolute', top: 0, right: paddings.x4, height: 0, justifyContent: 'center'},
  badge: {
    ...components.rowAI,
    gap: 2,
    minHeight: MIN_BADGE_HEIGHT,
    paddingHorizontal: paddings.x3,
    borderRadius: roundings.Rounded,
    backgroundColor: surface.surfaceAccentBlack,
  },
  badgeText: {color: text.inverseTextPrimary},
}));
