import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {LineControlButtonRounded, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

type DocumentItemProps = {
  readonly text: string;
  /** Passed to `onPress`. */
  readonly link: string;
  readonly isLoading: boolean;
  readonly onPress: (link: string) => void;
};

export const DocumentItem = memo(({text, link, isLoading, onPress}: DocumentItemProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.item}>
      <LineControlButtonRounded
        size="s"
        icon={IconNames.documentsDocument24}
        title={{text, style: 'semibold'}}
        roundButtonSize="s"
        roundButtonStyle="secondary"
        roundButtonIcon={IconNames.generalDownload16}
        isLoading={isLoading}
        onRoundButtonPress={() => onPress(link)}
        prefixTestID="Document"
      />
    </View>
  );
});

const SKELETON_ROWS = {short: [0], secondary: [0, 1, 2, 3]};

export const DocumentsSkeleton = memo(({variant}: {readonly variant?: string}) => {
  const {styles, theme} = useStyles(stylesheet);
  const borderRadius = theme.roundings.x6;
  return (
    <Skeleton padding={0}>
      <View style={styles.lines}>
        <Rectangle width={88} height={20} borderRadius={borderRadius} />
        <View style={styles.texts}>
          <Rectangle width="100%" height={20} borderRadius={borderRadius} />
          <Rectangle width={74} height={20} borderRadius={borderRadius} />
        </View>
      </View>
      <View style={styles.rows}>
        {SKELETON_ROWS[variant === 'secondary' ? 'secondary' : 'short'].map(row => (
          <Rectangle key={row} width="100%" height={45} borderRadius={borderRadius} />
        ))}
      </View>
    </Skeleton>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  item: {width: '100%', paddingVertical: paddings.x4},
  lines: {gap: paddings.x2},
  texts: {gap: paddings.x1},
  rows: {gap: paddings.x2, marginTop: paddings.x6},
}));
