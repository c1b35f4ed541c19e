import {
  createStyleSheet,
  ETextDarkColor,
  type SurfaceColorToken,
  type TextColorToken,
  useStyles,
} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import {type IconName, IconNames} from '../icons/names';
import {Illustration} from '../images/illustration';
import type {PictureSource} from '../images/picture.types';

export interface LeftViewProps {
  /** If missing, a check mark is shown. */
  type?: 'image' | 'icon';
  image?: {
    source: PictureSource;
    borderWidth?: number;
    rounding?: number;
    backgroundColor?: SurfaceColorToken;
    borderColor?: SurfaceColorToken;
  };
  icon?: {name: IconName; color?: TextColorToken};
}

/** The picture or icon before the text of a snackbar, for use on its dark background. */
export const LeftView = memo<LeftViewProps>(({type, image, icon}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {surface} = theme.colors;
  const renderContent = () => {
    if (type === 'image' && image) {
      const {source, borderWidth, rounding = theme.roundings.Rounded, backgroundColor, borderColor} = image;
      return (
        <Illustration
          source={source}
          width={40}
          height={40}
          rounding={rounding}
          borderWidth={borderWidth}
          backgroundColor={backgroundColor && surface[backgroundColor]}
          borderColor={borderColor && surface[borderColor]}
        />
      );
    }
    return type === 'icon' && icon ? (
      <Icon name={icon.name} color={ETextDarkColor[icon.color ?? 'onDarkTextPrimary']} />
    ) : (
      <Icon name={IconNames.notificationCheckRound40} size={40} color={surface.onDarkSurfaceAccent} />
    );
  };
  return <View style={styles.box}>{renderContent()}</View>;
});

const stylesheet = createStyleSheet(({paddings}) => ({box: {marginRight: paddings.x4}}));
