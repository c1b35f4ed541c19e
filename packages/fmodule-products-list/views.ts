export {useSpawnModule} from './src/use-spawn-module';
