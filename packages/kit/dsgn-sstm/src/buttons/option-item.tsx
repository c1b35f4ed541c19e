/*
 * Fills an option card with a bold title and a chevron pointing right. Selection, pressing and
 * test props go straight on to OptionContainer, which handles them.
 */
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {Typography} from '../text/typography';
import {OptionContainer, type OptionContainerProps} from './option-container';

/**
 * The content and the style are left out because this component sets both itself.
 */
export interface OptionItemProps extends Omit<OptionContainerProps, 'children' | 'style'> {
  title: string;
}

/** An option that opens another screen or sheet. */
export const OptionItem = ({title, ...props}: OptionItemProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <OptionContainer {...props} style={styles.container}>
      <Typography.BodyMBold style={styles.title}>{title}</Typography.BodyMBold>
      <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textSecondary} />
    </OptionContainer>
  );
};

/**
 * These container styles are merged over those of the option card, so its border and padding stay
 * unless a key is repeated here.
 */
const stylesheet = createStyleSheet(({components, paddings}) => ({
  container: {...components.aic, gap: paddings.x4},
  title: components.flex,
}));
