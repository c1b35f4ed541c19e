import type {Point} from '@lmco/core-utils';
import type {PictureSource} from '@lmco/dsgn-sstm';
import {createStyleSheet, Shadows, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {tMap} from '@lmco/smodule-daas-select-address';
import {FastImage} from '@lmco/utils-images/views';
import {MarkerView} from '@lmco/utils-map/views';
import {View} from 'react-native';
import daasPackageDestination from '../../assets/destination.webp';
import daasPackage from '../../assets/package.webp';

export const DAAS_MARKER_CONTENT_HEIGHT = 48;
const DOT_SIZE = 14;
const GAP = 4;
const MARKER_HEIGHT = DAAS_MARKER_CONTENT_HEIGHT + GAP + DOT_SIZE;
/** Places the middle of the dot on the point. */
const ANCHOR_Y = (MARKER_HEIGHT - DOT_SIZE / 2) / MARKER_HEIGHT;

type ContentProps = {
  readonly title?: string;
  readonly subtitle?: string | undefined;
  readonly img: PictureSource;
  readonly redraw?: () => void;
};

/** Label of a marker: what happens there, and when. */
export const DaasMarkerContent = ({title = '', subtitle, img, redraw}: ContentProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.marker} onLayout={redraw}>
      <View style={styles.label}>
        <FastImage source={img} style={styles.picture} onLoad={redraw} />
        <View>
          <Typography.BodyS style={styles.title} numberOfLines={1} maxFontSizeMultiplier={1}>
            {title}
          </Typography.BodyS>
          {subtitle ? (
            <Typography.BodyMBold style={styles.subtitle} numberOfLines={1} maxFontSizeMultiplier={1}>
              {subtitle}
            </Typography.BodyMBold>
          ) : null}
        </View>
      </View>
      <View style={styles.dot} />
    </View>
  );
};

type MarkerProps = Point & Omit<ContentProps, 'redraw'>;

export const DaasMarker = ({lat, lon, ...content}: MarkerProps) => (
  <MarkerView lat={lat} lon={lon} anchorY={ANCHOR_Y}>
    {redraw => <DaasMarkerContent {...content} redraw={redraw} />}
  </MarkerView>
);

type Props = {
  readonly from?: Point | null | undefined;
  readonly to?: Point | null | undefined;
  readonly fromTime?: string | undefined;
  readonly toTime?: string | undefined;
};

/** Markers of both points. */
export const Points = ({from, to, fromTime, toTime}: Props) => (
  <>
    {from ? (
      <DaasMarker
        key={`from ${from.lat} ${from.lon}`}
        lat={from.lat}
        lon={from.lon}
        title={tMap('map.takeIn')}
        subtitle={fromTime}
        img={daasPackage}
      />
    ) : null}
    {to ? (
      <DaasMarker
        key={`to ${to.lat} ${to.lon}`}
        lat={to.lat}
        lon={to.lon}
        title={tMap('map.delivery')}
        subtitle={toTime}
        img={daasPackageDestination}
      />
    ) : null}
  </>
);

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  marker: {alignItems: 'center', gap: GAP, height: MARKER_HEIGHT},
  label: {
    ...components.rowAI,
    gap: paddings.x4,
    height: DAAS_MARKER_CONTENT_HEIGHT,
    paddingLeft: paddings.x4,
    paddingRight: 14,
    borderRadius: DAAS_MARKER_CONTENT_HEIGHT / 2,
    backgroundColor: colors.surface.surfacePrimary,
    ...Shadows.Hard.S,
  },
  picture: {width: 32, height: 32},
  title: {color: colors.text.textTertiary},
  subtitle: {lineHeight: 18},
  dot: {
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderRadius: DOT_SIZE / 2,
    borderWidth: 3,
    borderColor: colors.surface.surfacePrimary,
    backgroundColor: colors.text.textPrimary,
  },
}));
