/*
 * Reads the app's route tables with the TypeScript parser and flattens them into a list of pages,
 * each with its full path and the guards met on the way down. The walk is recursive: a table is
 * split into entries, an entry into fields, and child tables are walked with the path and guards
 * gathered so far. Wherever a name stands in place of a literal, it is followed to its constant,
 * through imports into other files if need be. Syntax that the walk doesn't know throws.
 */
import { readFileSync } from 'node:fs';
import { dirname, resolve } from 'node:path';
import ts from 'typescript';

export interface PageRoute {
  /** From the root, parameters as they stand in the table: `/company-dashboard/view-invoice/:id`. */
  path: string;
  /** The names of the guards on the way to it. */
  guards: string[];
}

/** Every page of the app. The tables are read as text: Angular's code doesn't run in Node. */
export function pageRoutes(): PageRoute[] {
  return pagesOf(constant(parsed(resolve(import.meta.dirname, '../src/app/app.routes')), 'routes'), {
    path: '',
    guards: [],
  });
}

function pagesOf(table: ts.Expression, above: PageRoute): PageRoute[] {
  return elementsOf(table).flatMap((entry) => {
    const { path, redirectTo, canActivate, canActivateChild, children, loadChildren } = fieldsOf(entry);
    // A redirect is no page. It goes before its path is checked.
    if (redirectTo) return [];
    if (!path || !ts.isStringLiteral(path)) return unreadable(entry);
    const guards = [canActivate, canActivateChild].flatMap((list) => (list ? elementsOf(list) : []));
    // Below `/company-dashboard` the path `view-invoice/:id` gives
    // `/company-dashboard/view-invoice/:id`; an empty path adds no slash. Guards are kept as
    // source text, the outer ones first.
    const route = {
      path: path.text ? `${above.path}/${path.text}` : above.path,
      guards: [...above.guards, ...guards.map((guard) => guard.getText())],
    };
    // An entry with a table below it isn't listed itself, only what that table holds.
    const below = children ?? (loadChildren && lazyTable(loadChildren));
    return below ? pagesOf(below, route) : [route];
  });
}

function elementsOf(list: ts.Expression): ts.Expression[] {
  if (ts.isIdentifier(list)) return elementsOf(constant(list.getSourceFile(), list.text));
  if (!ts.isArrayLiteralExpression(list)) return unreadable(list);
  return list.elements.flatMap((element) => (ts.isSpreadElement(element) ? elementsOf(element.expression) : [element]));
}

function fieldsOf(route: ts.Expression): Partial<Record<string, ts.Expression>> {
  if (ts.isIdentifier(route)) return fieldsOf(constant(route.getSourceFile(), route.text));
  if (!ts.isObjectLiteralExpression(route)) return unreadable(route);
  // A later field replaces an earlier one of the same name, spread or not, as in the running
  // object.
  return Object.fromEntries(
    route.properties.flatMap((field) => {
      if (ts.isSpreadAssignment(field)) return Object.entries(fieldsOf(field.expression));
      if (ts.isShorthandPropertyAssignment(field)) return [[field.name.text, field.name]];
      return ts.isPropertyAssignment(field) ? [[field.name.getText(), field.initializer]] : unreadable(field);
    }),
  );
}

function lazyTable(load: ts.Expression): ts.Expression {
  // `() => import('./a.routes').then((m) => m.routes)` gives `./a.routes` and `routes`.
  const [, from, name] = /import\('(.+?)'\).*\bm\.(\w+)/s.exec(load.getText()) ?? unreadable(load);
  return constant(imported(load.getSourceFile(), from), name);
}

/** The value of a constant that the file declares or imports. */
function constant(file: ts.SourceFile, name: string): ts.Expression {
  const declared = file.statements
    .filter(ts.isVariableStatement)
    .flatMap(({ declarationList }) => [...declarationList.declarations])
    .find((declaration) => declaration.name.getText() === name);
  if (declared?.initializer) return declared.initializer;
  const from = new RegExp(`import {[^}]*\\b${name}\\b[^}]*} from '(.+?)'`).exec(file.text);
  if (!from) throw new Error(`${file.fileName} has no constant ${name}`);
  return constant(imported(file, from[1]), name);
}

const imported = (file: ts.SourceFile, from: string) => parsed(resolve(dirname(file.fileName), from));

/**
 * The last argument links nodes to their parents, which `getText` and `getSourceFile` rely on.
 */
const parsed = (module: string) =>
  ts.createSourceFile(`${module}.ts`, readFileSync(`${module}.ts`, 'utf8'), ts.ScriptTarget.Latest, true);

function unreadable(node: ts.Node): never {
  throw new Error(`Can't read this as part of a route table in ${node.getSourceFile().fileName}: ${node.getText()}`);
}
