import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

const LINE_KEYS = [1, 2];

/** The skeleton of a month: a crown with its name, and the goals that it was given for. */
export const MonthsSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {surfacePrimary} = theme.colors.surface;
  return (
    <View style={styles.page} testID="CrownsLoading">
      <Skeleton padding={0}>
        <View style={styles.tabs}>
          {/* The skeleton is white, because the page is already grey. */}
          <Rectangle width="100%" height={40} radius={20} backgroundColor={surfacePrimary} />
        </View>
      </Skeleton>
      <PageBlock>
        <Skeleton padding={0}>
          <View style={styles.head}>
            <Rectangle width={128} height={128} radius={64} />
            <Rectangle width={168} height={26} radius={8} />
            <Rectangle width={128} height={20} radius={8} />
          </View>
        </Skeleton>
      </PageBlock>
      <PageBlock title={t('goals')}>
        <Skeleton padding={0}>
          <View style={styles.lines}>
            {LINE_KEYS.map(line => (
              <Rectangle key={line} width="100%" height={36} radius={8} />
            ))}
          </View>
        </Skeleton>
      </PageBlock>
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  page: {gap: paddings.x4, paddingTop: paddings.x4},
  tabs: {paddingHorizontal: paddings.x8},
  head: {alignItems: 'center', gap: paddings.x3},
  lines: {gap: paddings.x6},
}));
