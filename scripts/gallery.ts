import {main, quietExpo, runAloud} from './run';
import {buildGallery} from './web-build';

const PORT = '8090';

/** `npm run gallery` opens the components; `npm run gallery -- build/gallery` writes the pages into a folder. */
main(async () => {
  const [folder] = process.argv.slice(2);
  if (folder) {
    await buildGallery(folder);
    return true;
  }
  console.log(`Gallery  http://localhost:${PORT}\n`);
  return runAloud('expo', ['start', '--web', '--port', PORT], {...quietExpo, GALLERY: '1'});
});
