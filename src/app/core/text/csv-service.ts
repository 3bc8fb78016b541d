import { Service } from '@angular/core';
import { parseCsvData } from './csv';

@Service()
export class CsvService {
  readonly parseCsvData = parseCsvData;

  /** Fails when the file can't be read. */
  async getCsvContent(file: Blob): Promise<Record<string, string>[]> {
    return parseCsvData(await file.text());
  }
}
