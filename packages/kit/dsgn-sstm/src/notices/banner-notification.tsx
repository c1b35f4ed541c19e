import {createStyleSheet, type TextColorToken, type Theme, useStyles} from '@lmco/core-theme';
import {combineTestID, testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {ButtonText} from '../buttons/button-text';
import {useRetryOnReconnect} from '../empty-states/use-retry-on-reconnect';
import {Icon} from '../icons/icon';
import {type IconName, IconNames} from '../icons/names';
import {getIconSize} from '../icons/size';
import {Illustration} from '../images/illustration';
import type {PictureSource} from '../images/picture.types';
import {PressArea} from '../pressing/press-area';
import {PressLabel, PressSurface} from '../pressing/press-surface';
import {PlainText} from '../text/text-by-style';
import {t} from '../texts';

export type BannerText =
  string | {text: string; size?: 's' | 'm'; style?: 'regular' | 'semibold'; color?: TextColorToken};

export interface BannerIcon {
  name: IconName;
  color?: string;
}

export interface BannerNotificationProps {
  type?: 'default' | 'white' | 'attention' | 'error';
  title?: BannerText;
  description?: BannerText;
  icon?: BannerIcon;
  illustration?: {source: PictureSource; width: number; height: number};
  /** Shown at the end, to indicate that the banner opens something. */
  rightIcon?: BannerIcon;
  action?: {text: string; onPress: () => void};
  onPress?: () => void;
  /** Adds a close button. The parent must remove the banner. */
  onRequestClose?: () => void;
  /** The close button's label for screen readers, "Закрыть" by default. */
  closeLabel?: string;
  verticalAlign?: 'center';
  /** One of the theme's shadows. */
  shadow?: StyleProp<ViewStyle>;
  prefixTestID?: string;
}

const getTextStyle = (record: Exclude<BannerText, string>, weight: 'regular' | 'semibold', theme: Theme) => {
  const {size = 'm', style = weight, color = 'textPrimary'} = record;
  const {BodyS, BodySBold, BodyM, BodyMBold} = theme.typography;
  const fonts = {s: {regular: BodyS, semibold: BodySBold}, m: {regular: BodyM, semibold: BodyMBold}};
  return [fonts[size][style], {color: theme.colors.text[color]}];
};

/** A message within the content of a screen. */
export const BannerNotification = memo<BannerNotificationProps>(
  ({
    type = 'default',
    title,
    description,
    icon,
    illustration,
    rightIcon,
    action,
    onPress,
    onRequestClose,
    closeLabel = t('accessibility.close'),
    verticalAlign,
    shadow,
    prefixTestID,
  }) => {
    const {styles, theme} = useStyles(stylesheet, {
      type: type === 'default' ? undefined : type,
      verticalAlign,
    });
    useRetryOnReconnect(action?.text, action?.onPress);
    const testID = combineTestID(prefixTestID, 'BannerNotification');

    const renderText = (text: BannerText | undefined, weight: 'regular' | 'semibold') => {
      const record = typeof text === 'string' ? {text} : text;
      return record?.text ? (
        <PlainText style={getTextStyle(record, weight, theme)}>{record.text}</PlainText>
      ) : null;
    };
    const renderIcon = ({name, color}: BannerIcon) => (
      <Icon name={name} size={getIconSize(name)} color={color} />
    );
    return (
      <PressSurface onPress={onPress} testID={testID} style={[styles.banner, shadow]}>
        {illustration && <Illustration {...illustration} />}
        {icon && <View style={styles.icon}>{renderIcon(icon)}</View>}
        <View style={styles.main}>
          <PressLabel onPress={onPress} style={styles.texts}>
            {renderText(title, 'semibold')}
            {renderText(description, 'regular')}
          </PressLabel>
          {action && (
            <View style={styles.action}>
              <ButtonText
                title={action.text}
                onPress={action.onPress}
                enableLeftPadding={false}
                prefixTestID={testID}
              />
            </View>
          )}
        </View>
        {rightIcon && <View style={styles.rightIcon}>{renderIcon(rightIcon)}</View>}
        {onRequestClose && (
          <PressArea
            {...testProps(testID, 'Close')}
            aria-label={closeLabel}
            onPress={onRequestClose}
            drawnHeight={16}
            style={({pressed}) => [styles.close, pressed && styles.pressed]}
          >
            <Icon name={IconNames.lineCross16} size={16} color={theme.colors.text.textSecondary} />
          </PressArea>
        )}
      </PressSurface>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, banner}}) => ({
  banner: {
    ...components.row,
    alignItems: 'flex-start',
    gap: paddings.x5,
    padding: paddings.x6,
    borderRadius: roundings.x8,
    variants: {
      type: {
        default: {backgroundColor: surface.surfaceSolidSecondary},
        white: {backgroundColor: surface.surfacePrimary},
        attention: {backgroundColor: banner.bannersDefaultBannerGold},
        error: {backgroundColor: banner.bannersDefaultBannerRed},
      },
      verticalAlign: {center: {alignItems: 'center'}},
    },
  },
  // Aligns the icon with the first line of text.
  icon: {minHeight: 20, justifyContent: 'center'},
  rightIcon: {alignSelf: 'center'},
  main: components.flex,
  texts: {gap: paddings.x1},
  // Compensates for the button's height, which is larger than its text to make it easier to press.
  action: {marginBottom: -paddings.x4},
  close: {alignSelf: 'flex-start', marginTop: paddings.x1},
  pressed: {opacity: 0.6},
}));
