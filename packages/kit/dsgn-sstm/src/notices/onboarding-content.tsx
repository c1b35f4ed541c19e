import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID, testProps} from '@lmco/utils-views';
import {memo, type ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {ButtonDefault, type ButtonDefaultProps} from '../buttons/button-default';
import {ButtonText, type ButtonTextProps} from '../buttons/button-text';
import {Illustration} from '../images/illustration';
import type {PictureSource} from '../images/picture.types';
import {useHintAnnounce} from '../text/live-text';
import {Typography} from '../text/typography';

export interface OnboardingContentProps {
  title: string;
  description?: string;
  /** Shown above the texts. */
  headerContent?: ReactNode;
  /** A picture that is shown if there is no `headerContent`. */
  imageSource?: PictureSource;
  buttonProps?: (ButtonTextProps & {type: 'text'}) | (ButtonDefaultProps & {type?: 'default'});
  extraContainerStyle?: StyleProp<ViewStyle>;
  prefixTestID?: string;
}

const renderButton = (props: NonNullable<OnboardingContentProps['buttonProps']>, prefixTestID: string) => {
  if (props.type === 'text') {
    const {type: _, ...button} = props;
    return <ButtonText disableAlignSelf prefixTestID={prefixTestID} {...button} />;
  }
  const {type: _, ...button} = props;
  return <ButtonDefault prefixTestID={prefixTestID} {...button} />;
};

/** The content of a tooltip that introduces a new feature. */
export const OnboardingContent = memo<OnboardingContentProps>(
  ({title, description, headerContent, imageSource, buttonProps, extraContainerStyle, prefixTestID}) => {
    const {styles} = useStyles(stylesheet);
    useHintAnnounce(description ? `${title}\n${description}` : title);
    return (
      <View {...testProps(prefixTestID, 'OnboardingContent')} style={[styles.container, extraContainerStyle]}>
        {headerContent ??
          (imageSource !== undefined && (
            <Illustration source={imageSource} width="100%" height={76} preserveAspectRatio />
          ))}
        <View style={styles.texts}>
          <Typography.BodyLBold style={styles.title} accessibilityRole="header">
            {title}
          </Typography.BodyLBold>
          {description ? <Typography.BodyM style={styles.description}>{description}</Typography.BodyM> : null}
        </View>
        {buttonProps && renderButton(buttonProps, combineTestID(prefixTestID, 'OnboardingContent'))}
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  container: {...components.aic, gap: paddings.x4},
  texts: {gap: paddings.x2},
  title: {textAlign: 'center'},
  description: {textAlign: 'center', color: colors.text.textSecondary},
}));
