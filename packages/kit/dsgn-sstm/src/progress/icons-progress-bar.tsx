import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {Fragment, memo} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import type {IconName} from '../icons/names';

export interface IconsProgressBarProps {
  points: {
    /** Each icon can be used only once. */
    icons: readonly IconName[];
    /** The index of the last reached icon, or -1 for none. */
    iconActiveIndex: number;
    /** The index of the icon at the end of the last reached line. */
    lineAcitveIndex: number;
  };
  activeColor: string;
  inactiveColor: string;
  inactiveLineColor?: string;
}

/** Icons connected by lines, which are coloured up to the current step. */
export const IconsProgressBar = memo<IconsProgressBarProps>(
  ({
    points: {icons, iconActiveIndex, lineAcitveIndex},
    activeColor,
    inactiveColor,
    inactiveLineColor = inactiveColor,
  }) => {
    const {styles} = useStyles(stylesheet);
    return (
      <View style={styles.row}>
        {icons.map((name, index) => (
          <Fragment key={name}>
            {index > 0 && (
              <View
                style={[
                  styles.line,
                  {backgroundColor: index <= lineAcitveIndex ? activeColor : inactiveLineColor},
                ]}
              />
            )}
            <Icon name={name} color={index <= iconActiveIndex ? activeColor : inactiveColor} />
          </Fragment>
        ))}
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, roundings}) => ({
  row: {...components.rowAI, height: 32, paddingHorizontal: paddings.x8},
  line: {flex: 1, height: 2, borderRadius: roundings.x2, marginHorizontal: paddings.x2},
}));
