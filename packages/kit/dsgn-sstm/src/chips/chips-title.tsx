import {deprecatedTypography, useTheme} from '@lmco/core-theme';
import {memo} from 'react';
import {StyleSheet} from 'react-native';
import {OlderIcon} from '../icons/icon';
import {OlderIconNames} from '../icons/names';
import {Row} from '../older-kit/boxes';
import {PlainText} from '../text/text-by-style';
import {ESize, ESpacings} from '../tokens/older-kit';

export interface ChipsTitleProps {
  title: string;
  isActive?: boolean;
  /** Shows the icon for fast delivery. */
  icon?: boolean;
}

export const ChipsTitle = memo<ChipsTitleProps>(({title, isActive = false, icon = false}) => {
  const {textColors} = useTheme();
  const color = isActive ? textColors.inverseTextPrimary : textColors.textPrimary;
  const text = (
    <PlainText
      style={[styles.title, icon && styles.afterIcon, {color}]}
      numberOfLines={1}
      ellipsizeMode="tail"
    >
      {title}
    </PlainText>
  );
  if (!icon) return text;
  return (
    <Row alignItems="center" justifyContent="center">
      <OlderIcon name={OlderIconNames.fastDelivery} size={ESize.s24} color={color} />
      {text}
    </Row>
  );
});

const styles = StyleSheet.create({
  title: {...deprecatedTypography.BodySBold, flexShrink: 1},
  afterIcon: {marginLeft: ESpacings.s4},
});
