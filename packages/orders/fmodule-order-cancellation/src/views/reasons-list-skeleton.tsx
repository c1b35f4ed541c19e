import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

const LINE_WIDTHS = ['70%', '80%', '70%'] as const;

export const ReasonsListSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {roundings} = theme;
  return (
    <View style={styles.page}>
      <View style={styles.island}>
        <Skeleton padding={0}>
          {LINE_WIDTHS.map((width, index) => (
            <Rectangle key={index} width={width} height={16} radius={roundings.x2} marginTop={56} />
          ))}
        </Skeleton>
      </View>
      <View style={styles.footer}>
        <Skeleton padding={0}>
          <Rectangle width="100%" height={56} radius={roundings.x4} marginTop={56} />
        </Skeleton>
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  page: {flex: 1},
  island: {
    marginTop: paddings.x4,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x12,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  footer: {position: 'absolute', left: 0, right: 0, bottom: 0, padding: paddings.x8},
}));
