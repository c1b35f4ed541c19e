import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import type {IconName} from '../icons/names';
import {getIconSize} from '../icons/size';
import {Typography} from '../text/typography';

type NodeType = 'primary' | 'secondary' | 'hidden';

export interface VertexProps {
  type?: NodeType;
  icon?: IconName;
  text?: string;
}

/** A node of a progress line, with a label or as a dot. */
export const Vertex = memo<VertexProps>(({type = 'primary', icon, text}) => {
  const {styles, theme} = useStyles(stylesheet, {type, hasContent: Boolean(icon || text)});
  const {inverseTextPrimary, textPrimary} = theme.colors.text;
  return (
    <View style={styles.node} aria-hidden={type === 'hidden'}>
      {icon && (
        <Icon
          name={icon}
          size={getIconSize(icon)}
          color={type === 'primary' ? inverseTextPrimary : textPrimary}
        />
      )}
      {text ? (
        <Typography.BodySBold style={styles.text} numberOfLines={1}>
          {text}
        </Typography.BodySBold>
      ) : null}
    </View>
  );
});

export interface LineProps {
  type?: NodeType;
}

/** Connects two nodes. */
export const Line = memo<LineProps>(({type = 'primary'}) => {
  const {styles} = useStyles(stylesheet, {type});
  return <View style={styles.line} />;
});

export const Progress = {Vertex, Line};

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => {
  const fills = {
    primary: {backgroundColor: surface.surfaceAccentBlack},
    secondary: {backgroundColor: surface.surfaceSolidTertiary},
    hidden: {opacity: 0},
  };
  return {
    node: {
      ...components.rowAI,
      borderRadius: roundings.x8,
      gap: paddings.x2,
      variants: {
        type: fills,
        hasContent: {
          true: {paddingVertical: paddings.x2, paddingHorizontal: paddings.x3},
          false: {padding: paddings.x2},
        },
      },
    },
    text: {
      variants: {type: {primary: {color: text.inverseTextPrimary}, secondary: {color: text.textPrimary}}},
    },
    line: {flex: 1, height: 2, marginHorizontal: paddings.x1, variants: {type: fills}},
  };
});
