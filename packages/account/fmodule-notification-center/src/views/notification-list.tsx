import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Badge, PageBlock, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {NotificationRecord} from '@lmco/smodule-notifications';
import {memo} from 'react';
import {View} from 'react-native';
import type {NotificationsOfDay} from '../days';
import {getDateForSectionItem} from '../days';
import {t} from '../texts';

type OpenNotification = (notification: NotificationRecord) => void;
type RowProps = {readonly notification: NotificationRecord; readonly onPress: OpenNotification};

const Row = memo(({notification, onPress}: RowProps) => {
  const {title, body, sentTime, status, data} = notification;
  const isExpired = status === 'expired';
  const isNew = status !== 'read' && !isExpired;
  const {styles, theme} = useStyles(stylesheet, {isExpired});
  const time = getDateForSectionItem(sentTime);
  const mark = isExpired ? t('notActive') : isNew ? t('accessibility.unread') : '';
  const canOpen = data !== undefined && !isExpired;
  return (
    <PressArea
      accessible
      role={canOpen ? 'button' : 'none'}
      aria-label={[mark, title, body, time].filter(Boolean).join('. ')}
      isDisabled={!canOpen}
      onPress={() => onPress(notification)}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
      testID={`Notification-${status ?? 'unread'}`}
    >
      <View style={styles.head}>
        <View style={styles.title}>
          <Typography.BodyMBold style={styles.name} numberOfLines={2}>
            {title}
          </Typography.BodyMBold>
          {isNew ? <View style={styles.dot} /> : null}
        </View>
        <Typography.BodyS style={styles.time}>{time}</Typography.BodyS>
      </View>
      <Typography.BodyM style={styles.body}>{body}</Typography.BodyM>
      {isExpired ? (
        <View style={styles.mark}>
          <Badge
            type="secondary"
            size="m"
            content={t('notActive')}
            textColor={theme.colors.text.textSecondary}
          />
        </View>
      ) : null}
    </PressArea>
  );
});

type Props = NotificationsOfDay & {readonly onPress: OpenNotification};

/** The notifications of one day. */
export const NotificationList = memo(({title, items, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PageBlock title={title}>
      <View style={styles.day}>
        {items.map(notification => (
          <Row key={notification.uuid} notification={notification} onPress={onPress} />
        ))}
      </View>
    </PageBlock>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  day: {gap: paddings.x8},
  row: {gap: paddings.x1},
  pressed: {opacity: 0.6},
  head: {...components.row, gap: paddings.x6},
  title: {...components.rowAI, flex: 1, gap: paddings.x3},
  name: {flexShrink: 1, variants: {isExpired: {true: {color: colors.text.textTertiary}}}},
  dot: {width: 8, height: 8, borderRadius: 4, backgroundColor: colors.surface.surfaceAccentBlue},
  // Aligns the time with the title, which has a larger font.
  time: {marginTop: 2, color: colors.text.textTertiary},
  body: {
    marginRight: 48,
    color: colors.text.textSecondary,
    variants: {isExpired: {true: {color: colors.text.textTertiary}}},
  },
  mark: {marginTop: paddings.x2},
}));
