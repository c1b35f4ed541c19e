import type {VideoConfig} from '../server';

export type VideoBackgroundProps = {readonly videoConfig: VideoConfig};
