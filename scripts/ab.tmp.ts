import {launchBrowser} from '../e2e/browser';
import {rememberHome} from '../e2e/home';
import {lay, takePhone} from '../e2e/phone';
import {loadBuild, serveApp} from '../e2e/server';
(async () => {
  const names = process.argv.slice(3); const n = Number(process.argv[2]);
  const apps = await Promise.all(names.map(async f => serveApp(await loadBuild(f)))); const b = await launchBrowser(); const all = names.map(() => [] as number[]);
  for (let i=0;i<=n;i++) for (const [k, app] of [...apps.entries()].sort(() => Math.random()-0.5)) {
    await app.service.reset(); const c = await takePhone(b); await lay(c, await rememberHome(app.service.address)); const p = await c.newPage(); c.setDefaultTimeout(60000);
    await p.addInitScript(() => { const look=()=>{ const cs=document.querySelectorAll('[role="button"], [role="tab"], [role="link"], button, a'); if([...cs].some(x=>x.getBoundingClientRect().height>0)) performance.mark('usable'); else requestAnimationFrame(look)}; requestAnimationFrame(look);});
    const dev = await c.newCDPSession(p); await dev.send('Emulation.setCPUThrottlingRate',{rate:4});
    await p.goto(app.address); const m = await p.waitForFunction(() => performance.getEntriesByName('usable')[0]?.startTime); if (i) all[k]!.push(await m.jsonValue() as number); await c.close(); }
  for (const [k,a] of all.entries()) { a.sort((x,y)=>x-y); console.log(names[k], 'min', a[0]!|0, 'q1', a[a.length>>2]!|0, 'median', a[a.length>>1]!|0); }
  await b.close(); process.exit();
})();
