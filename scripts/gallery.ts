import {main, runWithOutput} from './run';
import {buildGallery, GALLERY_ENTRY} from './web-build';

const PORT = '8090';

/**
 * `npm run gallery` opens the gallery of components. `npm run gallery -- build/gallery` builds it into a
 * folder.
 */
main(async () => {
  const [folder] = process.argv.slice(2);
  if (folder) {
    await buildGallery(folder);
    return true;
  }
  return runWithOutput('vite', ['--port', PORT, '--bypass-lock'], {ENTRY: GALLERY_ENTRY});
});
