const { createHash } = require('node:crypto');

/**
 * The bundler puts every module that two lazily loaded screens share into one script that is loaded at the start, so
 * each new feature would make the first screen later. Here only what the home pages need stays in that script; each
 * lazy script gets copies of the rest that it needs. The module system takes the first copy and ignores the others.
 */
const shared = '__common-';
/** These are run late, but needed by every start: they come with that script, which saves two trips to the server. */
const roots = ['src/app/App.tsx', 'src/view/tab/Tab1.tsx', 'src/view/tab/TabStu.tsx'];

const moduleText = /^__d\([^]*?(?=^__[dr]\(|(?![^]))/gm;
/** How a module's text ends: its number and those of the modules that it needs, with the addresses of lazy ones. */
const moduleEnd = /^[^]*,(\d+),(\[(?:\d+|null|,)*\]|\{.*\})\);/;

function modulesOf(source) {
  return (source.match(moduleText) ?? []).map((text) => {
    const [, id, needs] = moduleEnd.exec(text);
    const { paths = {}, ...numbers } = JSON.parse(needs);
    return { id: Number(id), text, needs: Object.values(numbers).filter((need) => !(need in paths)) };
  });
}

const sourceOf = (modules) => modules.map(({ text }) => text.trimEnd() + '\n').join('');

function lightStart({ artifacts, assets }) {
  const scripts = artifacts.filter(({ type }) => type === 'js');
  const common = scripts.find(({ filename }) => filename.includes(shared));
  if (!common) return { artifacts, assets };

  const contents = new Map(scripts.map((script) => [script, modulesOf(script.source)]));
  const modules = new Map([...contents.values()].flat().map((module) => [module.id, module]));
  const addNeeds = (found, { id, needs }) => {
    if (found.has(id)) return found;
    found.add(id);
    needs.forEach((need) => modules.has(need) && addNeeds(found, modules.get(need)));
    return found;
  };
  const neededBy = (script) => contents.get(script).reduce(addNeeds, new Set());

  const inCommon = contents.get(common);
  const isRoot = ({ originFilename }) => roots.includes(originFilename);
  const isFirst = (script) => isRoot(script) || !script.metadata.isAsync;
  const kept = new Set(
    scripts.filter((script) => script !== common && isFirst(script)).flatMap((script) => [...neededBy(script)]),
  );
  const later = inCommon.filter(({ id }) => !kept.has(id));
  for (const script of scripts) {
    if (isFirst(script)) continue;
    const needed = neededBy(script);
    script.source = sourceOf(later.filter(({ id }) => needed.has(id))) + script.source;
  }
  common.source = sourceOf([
    ...inCommon.filter(({ id }) => kept.has(id)),
    ...scripts.filter(isRoot).flatMap((script) => contents.get(script)),
  ]);
  return { artifacts: renamed(artifacts, scripts), assets };
}

/** Browsers keep a script for as long as its name stays, and the names were made of the contents before. */
function renamed(artifacts, scripts) {
  const build = createHash('md5');
  scripts.forEach(({ source }) => build.update(source));
  const sign = build.digest('hex');
  const names = new Map(
    scripts.map(({ filename }) => [
      filename,
      filename.replace(/[0-9a-f]{32}/, (hash) =>
        createHash('md5')
          .update(hash + sign)
          .digest('hex'),
      ),
    ]),
  );
  const rename = (text) => text.replace(/_expo\/static\/js\/web\/[\w.-]+\.js/g, (name) => names.get(name) ?? name);
  return artifacts.map((artifact) => {
    if (!names.has(artifact.filename)) return artifact;
    const { metadata } = artifact;
    return {
      ...artifact,
      filename: rename(artifact.filename),
      source: rename(artifact.source),
      metadata: { ...metadata, requires: metadata.requires?.map(rename) },
    };
  });
}

module.exports = { lightStart };
