import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BadgeTag, type BadgeTagProps} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

type Props = BadgeTagProps & {
  readonly top?: number;
  readonly right?: number;
  readonly wrapperStyles?: StyleProp<ViewStyle>;
  readonly isBadgeVisible?: boolean;
  readonly children?: ReactNode;
};

/** Pins a small number to the upper right corner of what it holds. */
export const BadgeTagWrapper = (props: Props) => {
  const {top = 0, right = 0, wrapperStyles, isBadgeVisible = true, children, ...tag} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.box, wrapperStyles]}>
      {children}
      {isBadgeVisible ? (
        <View style={[styles.tag, {top, right}]}>
          <BadgeTag {...tag} />
        </View>
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  box: {alignSelf: 'flex-start', overflow: 'visible', padding: paddings.x1},
  tag: {position: 'absolute', pointerEvents: 'none'},
}));
