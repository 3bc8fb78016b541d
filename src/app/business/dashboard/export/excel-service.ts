import { Service, inject } from '@angular/core';
import { DeviceFiles } from '@app/core/device/device-files';

type Value = string | number | null | undefined;
export type Row = Readonly<Record<string, Value>>;

const XLSX = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet;charset=UTF-8';

/** The column names in the order in which they first occur, then the rows. No rows, no names. */
export function sheetOf(rows: readonly Row[]): Value[][] {
  const columns = [...new Set(rows.flatMap((row) => Object.keys(row)))];
  return rows.length ? [columns, ...rows.map((row) => columns.map((column) => row[column]))] : [];
}

@Service()
export class ExcelService {
  private readonly files = inject(DeviceFiles);

  /** Numbers become number cells, and texts stay texts even where they look like a formula. */
  async exportAsExcelFile(rows: readonly Row[], baseName: string): Promise<void> {
    const { default: writeExcelFile } = await import('write-excel-file/universal');
    const workbook = await writeExcelFile(sheetOf(rows), { sheet: 'data' }).toBlob();
    const address = await this.files.save(workbook, XLSX, `${baseName}_export_${Date.now()}.xlsx`);
    if (address) await this.files.open(address);
  }
}
